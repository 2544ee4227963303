import { system } from '@/device/system';

/**
 * The steps of the location check. The outcome of each task decides which sheet opens or which task follows. Normally:
 *
 *     readLastVerdict → readPermission → findVerdict (gets the position, and asks the server about it) → allowed
 *
 * A sheet opens if the player has to do something. Its button starts the next task (`BUTTON_TASKS`).
 */

export type GateSheet =
  /** Asks for the permission. */
  | 'permissionUnavailable'
  /** Explains how to allow the location in the settings, because the phone no longer asks. */
  | 'permissionDeniedPermanently'
  /** Only the approximate location is allowed so far. */
  | 'coarseError'
  | 'gpsOff'
  | 'processing'
  /** The check failed, and can be repeated. */
  | 'locationError'
  /** Playing for money is forbidden in this state of India. */
  | 'errorState'
  /** The player is outside India. */
  | 'errorCountry';

/** What the check does between two sheets. `gateTasks.ts` contains the code. */
export type GateTask =
  'readLastVerdict' | 'readPermission' | 'askPermission' | 'askPrecisePermission' | 'findVerdict' | 'openSettings';

/** What follows a task. Without a new `sheet`, the current one stays open. */
export interface GateStep {
  sheet?: GateSheet;
  task?: GateTask;
  /** The result of the whole check. */
  result?: 'passed' | 'restricted';
}

/** For each task, its possible outcomes and the step that follows each. */
export const GATE_FLOW = {
  readLastVerdict: {
    allowed: { result: 'passed' },
    needsNewCheck: { task: 'readPermission' },
  },
  readPermission: {
    ready: { sheet: 'processing', task: 'findVerdict' },
    // The Play Store edition checks so often that it shows a sheet only if something is wrong.
    readyWithoutSheet: { task: 'findVerdict' },
    gpsOff: { sheet: 'gpsOff' },
    notGranted: { sheet: 'permissionUnavailable' },
  },
  askPermission: {
    granted: { sheet: 'processing', task: 'findVerdict' },
    denied: {},
    onlyApproximate: { sheet: 'coarseError' },
    deniedPermanently: { sheet: 'permissionDeniedPermanently' },
  },
  askPrecisePermission: {
    granted: { sheet: 'processing', task: 'findVerdict' },
    denied: {},
    deniedPermanently: { sheet: 'permissionDeniedPermanently' },
  },
  findVerdict: {
    allowed: { result: 'passed' },
    stateRestricted: { sheet: 'errorState', result: 'restricted' },
    countryRestricted: { sheet: 'errorCountry', result: 'restricted' },
    // The permission is granted, but the settings may still hide the position.
    noPosition: { sheet: 'permissionDeniedPermanently' },
    gpsOff: { sheet: 'gpsOff' },
    failed: { sheet: 'locationError' },
  },
  openSettings: { opened: {} },
} as const satisfies Record<GateTask, Record<string, GateStep>>;

export type GateOutcome<Task extends GateTask> = keyof (typeof GATE_FLOW)[Task];

/** The task that a sheet's button starts. Other sheets have no button, or only a busy one. */
export const BUTTON_TASKS: Partial<Record<GateSheet, GateTask>> = {
  permissionUnavailable: 'askPermission',
  coarseError: 'askPrecisePermission',
  // If the permission is still granted, no dialog opens, and the check goes on to `findVerdict` at once.
  locationError: 'askPermission',
  permissionDeniedPermanently: 'openSettings',
  // On iOS, the permission may not have been requested yet.
  gpsOff: system === 'ios' ? 'readPermission' : 'findVerdict',
};
