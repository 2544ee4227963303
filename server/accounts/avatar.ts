export const AVATARS = 8;

/** Who has no picture of their own gets one of ours, the same everywhere. */
export const avatarOf = (id: number) => `/files/avatars/avatar-${(id % AVATARS) + 1}.png`;
