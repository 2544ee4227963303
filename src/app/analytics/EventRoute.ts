export const EventRoute = { HAMBURGER: 'Hamburger', LOBBY: 'Lobby' } as const;
