export const AVATAR_COUNT = 8;

/** Returns the default avatar of a player without a picture, the same one everywhere. */
export const avatarOf = (id: number) => `/files/avatars/avatar-${(id % AVATAR_COUNT) + 1}.png`;
