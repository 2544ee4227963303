// On phones, the whole app is loaded at once.
export {};
