import { system } from '@/device/system';

/** The sheets of the location check: why it can't continue yet, or at all. */
export type GateSheet =
  | 'permissionUnavailable'
  | 'permissionDeniedPermanently'
  | 'coarseError'
  | 'gpsOff'
  | 'processing'
  | 'locationError'
  | 'errorState'
  | 'errorCountry';

/** The tasks between two sheets, which `gateTasks.ts` carries out. */
export type GateTask =
  'readLastVerdict' | 'readPermission' | 'askPermission' | 'askPrecisePermission' | 'findVerdict' | 'openSettings';

export interface GateStep {
  /** If missing, the current sheet stays open. */
  sheet?: GateSheet;
  task?: GateTask;
  /** The result for the caller. */
  answer?: 'passed' | 'restricted';
}

/** How each task can end, and what follows. */
export const GATE_FLOW = {
  readLastVerdict: {
    passes: { answer: 'passed' },
    asksAnew: { task: 'readPermission' },
  },
  readPermission: {
    ready: { sheet: 'processing', task: 'findVerdict' },
    readyUnseen: { task: 'findVerdict' },
    gpsOff: { sheet: 'gpsOff' },
    notAllowed: { sheet: 'permissionUnavailable' },
  },
  askPermission: {
    granted: { sheet: 'processing', task: 'findVerdict' },
    denied: {},
    onlyApproximate: { sheet: 'coarseError' },
    deniedForGood: { sheet: 'permissionDeniedPermanently' },
  },
  askPrecisePermission: {
    granted: { sheet: 'processing', task: 'findVerdict' },
    denied: {},
    deniedForGood: { sheet: 'permissionDeniedPermanently' },
  },
  findVerdict: {
    passes: { answer: 'passed' },
    restrictsState: { sheet: 'errorState', answer: 'restricted' },
    restrictsCountry: { sheet: 'errorCountry', answer: 'restricted' },
    noPosition: { sheet: 'permissionDeniedPermanently' },
    gpsOff: { sheet: 'gpsOff' },
    failed: { sheet: 'locationError' },
  },
  openSettings: { opened: {} },
} as const satisfies Record<GateTask, Record<string, GateStep>>;

export type GateOutcome<Task extends GateTask> = keyof (typeof GATE_FLOW)[Task];

/** The task that a sheet's button starts. Other sheets have no button, or one that closes them. */
export const BUTTON_TASKS: Partial<Record<GateSheet, GateTask>> = {
  permissionUnavailable: 'askPermission',
  coarseError: 'askPrecisePermission',
  locationError: 'askPermission',
  permissionDeniedPermanently: 'openSettings',
  // On iOS, the permission may not have been requested yet.
  gpsOff: system === 'ios' ? 'readPermission' : 'findVerdict',
};
