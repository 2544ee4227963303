/*
 * A search field whose text lives here, while the parent gets a copy through a callback. The end
 * of the field shows a magnifying glass as long as it is empty, and a clear button otherwise.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { textsOf } from '@/platform/i18n/languagesJson';
import { ClearButton } from '@/platform/ui/fields/ClearButton';
import { TextField } from '@/platform/ui/fields/TextField';
import { Icon } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';

const texts = textsOf('addressVerification');

/** The field above the list of Indian states that filters it. The screen with the list receives each change. */
export function SearchBar({ setParentInputText }: { setParentInputText: (text: string) => void }) {
  const [text, setText] = useState('');
  // Typing and the clear button both go through here, so that the field and the parent's copy stay
  // the same. Clearing passes an empty string, which also brings the magnifying glass back. No
  // prop lets the parent set the text from outside.
  const change = (next: string) => {
    setText(next);
    setParentInputText(next);
  };
  return (
    <TextField
      placeholder={texts('searchForState')}
      value={text}
      onChangeText={change}
      autoCorrect={false}
      returnKeyType="search"
      end={
        text === '' ? (
          <MoreIcon name="magnifying-glass" size={normalize(20)} color={THEME.faintText} />
        ) : (
          <ClearButton onPress={() => change('')} style={styles.clear}>
            <Icon name="x" size={normalize(18)} color={THEME.faintText} />
          </ClearButton>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  clear: { alignItems: 'flex-end', height: normalize(48), justifyContent: 'center', width: normalize(40) },
});
