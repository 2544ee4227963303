import type { Express } from 'express';
import { loginRoutes } from './login/loginRoutes';
import { eventRoutes } from './logs/eventRoutes';
import type { World } from './world';

/** A feature adds its routes, sockets and control commands. One folder each. */
export type Feature = (world: World, app: Express) => void;

export const features: Feature[] = [eventRoutes, loginRoutes];
