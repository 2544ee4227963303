import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize, portraitWidth } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { COLORS } from '@/src/ui/theme/COLORS';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { TOOL_TIPS } from '../../engine/TOOL_TIPS';
import { DiceWalkthroughController } from '../../engine/walkthroughs/DiceWalkthroughController';

const { TOOL_TIPS: TIP_EVENT } = EM_UI_EVENTS.GAME_TABLE;

/** The frame of the player's own die. While new players are shown how to roll, the screen around it is darkened. */
export function HomePlayerDiceBackground({ isUserTurn }: { isUserTurn: boolean }) {
  const [isSpotlit, setIsSpotlit] = useState(false);

  useEffect(() => {
    if (!DiceWalkthroughController.isWalkthroughActive()) return;
    // NEW_DICE_FTUX is the tip that asks a new player to roll. NONE hides it, and has a `targetType` only after the
    // roll.
    return uiEventBus.on(TIP_EVENT, ({ type, targetType }) => {
      if (type === TOOL_TIPS.NEW_DICE_FTUX && !gameTableVariables.AutoRoll) setIsSpotlit(true);
      else if (type === TOOL_TIPS.NONE && targetType === TOOL_TIPS.NEW_DICE_FTUX) setIsSpotlit(false);
    });
  }, []);

  // Must come after the listener above: if the table opens during the player's turn, this emits the tip immediately.
  useEffect(() => {
    if (isUserTurn) DiceWalkthroughController.onSelfTurn();
  }, [isUserTurn]);

  /** Called when a turn ends, perhaps without a roll. `targetTip` hides the tip only if it is still shown. */
  const endSpotlight = useEffectEvent(() => {
    if (!isSpotlit) return;
    uiEventBus.emit(TIP_EVENT, { type: TOOL_TIPS.NONE, targetTip: TOOL_TIPS.NEW_DICE_FTUX });
    setIsSpotlit(false);
  });
  useEffect(() => {
    if (!isUserTurn) endSpotlight();
  }, [isUserTurn]);

  return (
    <>
      {isSpotlit && <LinearGradient colors={['transparent', COLORS.Black, COLORS.Black]} style={styles.spotlight} />}
      <View style={styles.frame} />
    </>
  );
}

const styles = StyleSheet.create({
  frame: {
    ...StyleSheet.absoluteFill,
    borderColor: '#696969',
    borderRadius: normalize(33),
    borderWidth: normalize(2),
  },
  spotlight: {
    bottom: normalize(-150),
    height: 280,
    pointerEvents: 'none',
    position: 'absolute',
    width: portraitWidth,
  },
});
