// Only browsers load the libraries separately from the app (see libraries.web.ts).
export {};
