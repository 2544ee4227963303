/** Only browsers need to be told what this key presses. */
export {};
