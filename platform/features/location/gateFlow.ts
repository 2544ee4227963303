import { system } from '@/device/system';

/** What the user is shown: why it cannot go on yet, or not at all. */
export type GateSheet =
  | 'permissionUnavailable'
  | 'permissionDeniedPermanently'
  | 'coarseError'
  | 'gpsOff'
  | 'processing'
  | 'locationError'
  | 'errorState'
  | 'errorCountry';

/** The work between two sheets; `gateTasks.ts` does it. */
export type GateTask =
  'readLastVerdict' | 'readPermission' | 'askPermission' | 'askPrecisePermission' | 'findVerdict' | 'openSettings';

export interface GateStep {
  /** The open one stays when there is no other. */
  sheet?: GateSheet;
  task?: GateTask;
  /** For whoever has asked. */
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

/** What the button of a sheet begins. The others have none, or one that closes. */
export const BUTTON_TASKS: Partial<Record<GateSheet, GateTask>> = {
  permissionUnavailable: 'askPermission',
  coarseError: 'askPrecisePermission',
  locationError: 'askPermission',
  permissionDeniedPermanently: 'openSettings',
  // An iPhone may have to ask for the permission yet.
  gpsOff: system === 'ios' ? 'readPermission' : 'findVerdict',
};
