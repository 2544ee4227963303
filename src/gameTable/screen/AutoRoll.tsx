import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { AUTO_ROLL } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { gameTableVariables } from '../engine/gameTableVariables';
import { battleLogger } from '../engine/logs/battleLogger';
import { LOGS_TYPE } from '../engine/logs/LOGS_TYPE';
import { TOOL_TIPS } from '../engine/TOOL_TIPS';
import { MixpanelEvents } from '../events';
import { Z_LEVELS } from './zLevels';

const { GAME_TABLE } = EM_UI_EVENTS;

/** A switch for auto-roll, which rolls the die automatically at the start of the player's turn. */
export function AutoRoll() {
  const [isOn, setIsOn] = useState(() => gameTableVariables.AutoRoll);
  useEffect(() => battleLogger.write(LOGS_TYPE.AUTO_ROLL, 'INITIAL_CONFIG', gameTableVariables.AutoRoll), []);

  const toggle = () => {
    const state = !isOn;
    setIsOn(state);
    void gameTableVariables.AutoRollSetAsync(state);
    if (state) uiEventBus.emit(GAME_TABLE.AUTO_ROLL_ENABLED);
    // Hide any tip, such as the one that suggests auto-roll.
    uiEventBus.emit(GAME_TABLE.TOOL_TIPS, { type: TOOL_TIPS.NONE });
    mixpanelEvent(MixpanelEvents.AUTO_ROLL_TOGGLED, { state });
    battleLogger.write(LOGS_TYPE.AUTO_ROLL, 'AUTO_ROLL_TAPPED', 'NEW_VALUE', state);
  };

  const top = gameTableVariables.GameBoardTop + gameTableVariables.GameBoardHeight - normalize(48);
  return (
    <TouchableView
      role="switch"
      aria-checked={isOn}
      aria-label="Auto roll"
      style={[styles.toggle, { top }]}
      hitSlop={HIT_SLOP}
      onPress={toggle}
    >
      <Image source={isOn ? AUTO_ROLL.ON : AUTO_ROLL.OFF} width={normalize(64)} height={normalize(20, 'height')} />
    </TouchableView>
  );
}

const HIT_SLOP = { bottom: 14, left: 14, right: 14, top: 14 } as const;

const styles = StyleSheet.create({
  toggle: { alignSelf: 'center', position: 'absolute', zIndex: Z_LEVELS.autoRoll },
});
