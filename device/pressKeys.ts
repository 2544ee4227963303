// Only browsers need code for the keys that press something: see pressKeys.web.ts.
export {};
