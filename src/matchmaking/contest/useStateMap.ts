import { useEffect, useEffectEvent, useState } from 'react';
import { candidateStates, type MapFrame, mapAtHome, mapWith, playersOn } from './playersOnMap';

/** The intro, in which the map zooms to the player's home state. */
export const INTRO_DELAY_MS = 500;
export const INTRO_MS = 1_500;
const REST_AFTER_INTRO_MS = 500;
/** The shortest time between two moves of the map, so that the player can follow each of them. */
const MIN_STEP_MS = 5_000;

/** The map can only start to move while it is "resting". The other phases end after a fixed time. */
type Phase = 'intro' | 'introOver' | 'moving' | 'resting';

const TIMED_PHASES: Record<Exclude<Phase, 'resting'>, { duration: number; next: Phase }> = {
  intro: { duration: INTRO_DELAY_MS + INTRO_MS, next: 'introOver' },
  introOver: { duration: REST_AFTER_INTRO_MS, next: 'resting' },
  moving: { duration: MIN_STEP_MS, next: 'resting' },
};

interface Input {
  home: string;
  restrictedStates: string;
  playerCount: number;
  frame: MapFrame;
}

/** Decides what the map shows, and when it moves. Players who join or leave within a few seconds share one move. */
export function useStateMap({ home, restrictedStates, playerCount, frame }: Input) {
  const [candidates] = useState(() => candidateStates(restrictedStates));
  const [map, setMap] = useState(() => mapAtHome(home));
  const [phase, setPhase] = useState<Phase>('intro');
  useEffect(() => {
    if (phase === 'resting') return;
    const { duration, next } = TIMED_PHASES[phase];
    const timer = setTimeout(setPhase, duration, next);
    return () => clearTimeout(timer);
  }, [phase]);

  const players = Math.max(1, playerCount);
  const move = useEffectEvent(() => {
    setMap(mapWith(players, map, home, candidates, frame));
    setPhase('moving');
  });
  const isMoveDue = phase === 'resting' && players !== playersOn(map);
  useEffect(() => {
    if (isMoveDue) move();
  }, [isMoveDue]);
  return { ...map, isIntroOver: phase !== 'intro' };
}
