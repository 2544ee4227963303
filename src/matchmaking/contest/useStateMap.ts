import { useEffect, useEffectEvent, useState } from 'react';
import { candidateStates, type MapFrame, mapAtHome, mapWith, playersOn } from './playersOnMap';

/** At first, the map moves to the player's home state. */
export const INTRO_DELAY_MS = 500;
export const INTRO_MS = 1_500;
const REST_AFTER_INTRO_MS = 500;
/** The shortest time between two moves, so that each of them can be followed. */
const MIN_STEP_MS = 5_000;

interface Input {
  home: string;
  restrictedStates: string;
  playerCount: number;
  frame: MapFrame;
}

export function useStateMap({ home, restrictedStates, playerCount, frame }: Input) {
  const [candidates] = useState(() => candidateStates(restrictedStates));
  const [map, setMap] = useState(() => mapAtHome(home));
  const [phase, setPhase] = useState<'intro' | 'introduced' | 'moving' | 'resting'>('intro');
  useEffect(() => {
    if (phase === 'resting') return;
    const [next, ms] = {
      intro: ['introduced', INTRO_DELAY_MS + INTRO_MS] as const,
      introduced: ['resting', REST_AFTER_INTRO_MS] as const,
      moving: ['resting', MIN_STEP_MS] as const,
    }[phase];
    const timer = setTimeout(setPhase, ms, next);
    return () => clearTimeout(timer);
  }, [phase]);

  const players = Math.max(1, playerCount);
  const move = useEffectEvent(() => {
    setMap(mapWith(players, map, home, candidates, frame));
    setPhase('moving');
  });
  const isDue = phase === 'resting' && players !== playersOn(map);
  useEffect(() => {
    if (isDue) move();
  }, [isDue]);
  return { ...map, isIntroduced: phase !== 'intro' };
}
