export const AVATAR_COUNT = 8;

/** Returns the picture of a player who has not chosen one. The same user id always gets the same picture. */
export const avatarOf = (id: number) => `/files/avatars/avatar-${(id % AVATAR_COUNT) + 1}.png`;
