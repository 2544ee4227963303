import { useSelector } from 'react-redux';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { CallState } from './influencerStore';

export const useAffiliate = () => useSelector((state: PlatformState) => state.influencerStore);

/** Returns the state of the latest call that this action started. Before the first one, it is "loading" too. */
export const useCallState = ({ type }: { type: string }): CallState => useAffiliate().calls[type] ?? 'loading';

export const dispatch = (action: { type: string }) => void TorvexPlatform.getStoreInstance()?.dispatch(action);
