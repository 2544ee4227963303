// Only browsers need code for the space key of a keyboard: see spaceKey.web.ts.
export {};
