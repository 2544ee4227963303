import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { loadSound } from '@/device/sound';
import { type SoundFile, sounds } from '@/src/sounds/sounds';
import { Button } from '@/src/ui/Button';

/** The gallery's section with a button for each sound of the game. The button also shows whether the sound played. */
export const Sounds = () => (
  <View style={styles.list}>
    {(Object.keys(sounds) as SoundFile[]).map((file) => (
      <SoundButton key={file} file={file} />
    ))}
  </View>
);

function SoundButton({ file }: { file: SoundFile }) {
  const [state, setState] = useState<'playing' | 'played' | 'failed'>();
  const play = () => {
    setState('playing');
    const sound = loadSound(sounds[file]);
    sound.play({
      onEnd: (isFinished) => {
        setState(isFinished ? 'played' : 'failed');
        sound.release();
      },
    });
  };
  return <Button type="PURPLE" text={file} subText={state} fontSize={10} height={56} onPress={play} />;
}

const styles = StyleSheet.create({ list: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
