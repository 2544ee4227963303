import type { Express } from 'express';
import type { World } from './world';

/** A feature adds its routes, sockets and control commands. One folder each; `features.ts` lists them. */
export type Feature = (world: World, app: Express) => void;
