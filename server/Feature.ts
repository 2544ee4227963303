import type { Express } from 'express';
import type { World } from './world';

/** A feature adds its routes, sockets and control commands. Each has its own folder; `features.ts` lists them all. */
export type Feature = (world: World, app: Express) => void;
