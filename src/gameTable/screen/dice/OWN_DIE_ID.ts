/** The id of the user's own die, which gets the keyboard's focus when something else at the table disappears with it. */
export const OWN_DIE_ID = 'own-die';
