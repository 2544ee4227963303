import type { Express } from 'express';
import type { World } from './world';

/** Adds one feature to the server: its routes, sockets and `/control` commands. `features.ts` lists them all. */
export type Feature = (world: World, app: Express) => void;
