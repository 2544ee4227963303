/** Only a browser has to be told what this key presses. */
export {};
