import { useSelector } from 'react-redux';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { CallState } from './influencerStore';

export const useAffiliate = () => useSelector((state: PlatformState) => state.influencerStore);

/** How the last call that this action began has ended; before the first one it is about to begin. */
export const useCallState = ({ type }: { type: string }): CallState => useAffiliate().calls[type] ?? 'loading';

export const dispatch = (action: { type: string }) => void TorvexPlatform.getStoreInstance()?.dispatch(action);
