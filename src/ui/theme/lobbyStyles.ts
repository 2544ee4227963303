import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { COLORS } from './COLORS';

/** Styles of the lobby's battle tiles and their play buttons. */
export const lobbyStyles = StyleSheet.create({
  topRowContainer: { height: normalize(32), paddingHorizontal: normalize(12) },
  divider: { opacity: 0.5 },
  playButton: { height: normalize(40), overflow: 'hidden', width: normalize(96) },
  instantContestActiveButton: { height: normalize(47), overflow: 'hidden', width: normalize(128) },
  instantMatchReqRow: {
    backgroundColor: COLORS.Yellow2,
    gap: normalize(2),
    height: normalize(16),
    width: '100%',
  },
  semiTransparent: { opacity: 0.5 },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.White5 },
  tag: { borderBottomLeftRadius: normalize(10), position: 'absolute', right: 0, top: 0 },

  // Currently unused
  battleInfoContainer: {
    borderRadius: normalize(10),
    maxWidth: normalize(328),
    minHeight: normalize(104),
    overflow: 'hidden',
  },
  battleInfoContainerParent: { borderRadius: normalize(10) },
  bodyContainer: { paddingBottom: normalize(12), paddingHorizontal: normalize(12) },
  withMinorPadding: { paddingHorizontal: normalize(4) },
  expandHitslop: { bottom: 20, left: 20, right: 20, top: 20 },
  goldShimmerLine: { backgroundColor: '#F4B016', height: 1 },
  instantMatchReqPrimContainer: { height: '100%', overflow: 'hidden', width: '100%' },
  tdsDescStyle: { color: COLORS.White8, textAlign: 'center' },
  tdsBlockDescStyle: { color: COLORS.White8, textAlign: 'left' },
  tdsInfoContainer: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  iIcon: { height: normalize(16), width: normalize(16) },
  tdsModalContainer: { backgroundColor: COLORS.purple8 },
  soundIcon: { height: normalize(50), width: normalize(50) },
});
