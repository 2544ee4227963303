// A phone has the whole app at once.
export {};
