import type { Express } from 'express';
import type { World } from './world';

/**
 * A function that adds one feature to the server: its routes, sockets and `/control` commands. `features.ts` lists them
 * all, and the server calls each once when it starts.
 */
export type Feature = (world: World, app: Express) => void;
