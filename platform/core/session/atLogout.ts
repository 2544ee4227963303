type Forget = () => unknown;

const memories: Forget[] = [];

/**
 * Whoever remembers something of the user says here, beside the memory, how to forget it. It happens after every
 * logout, once the store knows of it, and before another user signs in where a session ended without.
 */
export function atLogout(forget: Forget) {
  // The newest goes first: it may still use what older ones remember.
  memories.unshift(forget);
}

/** All begin at once, so that nothing of the next user can come in between. No failure keeps the others from it. */
export async function forgetUser(onFailure: (error: unknown) => void) {
  await Promise.all(memories.map(async (forget) => forget()).map((forgotten) => forgotten.catch(onFailure)));
}
