/*
 * Guides an applicant through three forms and sends the result, then shows a confirmation in their
 * place. The input and its checks live in one application object, created here and handed to
 * whichever form is shown; this component adds the current step, the furthest step and the
 * question before leaving. The continue button and the tabs move through `showStep`, and both
 * depend on which steps are complete. Going back has a single path, used by the header and the
 * back key alike.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useAuthStore } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName, stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Loader } from '@/platform/ui/Loader';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { Screen } from '@/platform/ui/Screen';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { KYCForm } from '../application/KYCForm';
import { ProfileForm } from '../application/ProfileForm';
import { SocialForm } from '../application/SocialForm';
import { SubmitSuccess } from '../application/SubmitSuccess';
import { useApplication } from '../application/useApplication';

const text = textsOf('influencerSubmission');

/**
 * The position in this list is the step number, and `isStepComplete` is read with the same index.
 * A step that is added or moved here needs the same place there.
 */
const STEPS = [
  { tab: 'profileTabTitle', title: 'profilePageTitle', Form: ProfileForm },
  { tab: 'kycTabTitle', title: 'kycPageTitle', Form: KYCForm },
  { tab: 'socialTabTitle', title: 'socialTitle', Form: SocialForm },
] as const;

/** The form to apply for the affiliate programme, in three steps. */
export function SubmitProfile({ navigation }: ScreenProps<'SubmitProfile'>) {
  // Called here and not in the forms, because the `key` on the screen below mounts a new form at
  // each step. What this hook holds survives that; state inside a form does not.
  const application = useApplication();
  const { activationDate, hasInput, isInactive, isSending, isStepComplete, isSubmitted, isUploading, submit } =
    application;
  // Counts from 0, while the counter and the tabs show it plus one: step 0 reads as 1 of 3.
  const [step, setStep] = useState(0);
  // Never goes down. After going from step 2 back to step 0 it is still 2, so the steps already
  // seen keep their check marks if they are complete.
  const [furthestStep, setFurthestStep] = useState(0);
  // Opens the sheet that asks before input is given up. Its main button and closing it both stay
  // on the form; the second button leaves the screen.
  const [isAskingToLeave, setAskingToLeave] = useState(false);
  const { userId } = useAuthStore();
  // The one place that changes the step, so that `furthestStep` cannot fall behind it.
  const showStep = (index: number) => {
    setStep(index);
    setFurthestStep(Math.max(furthestStep, index));
  };
  // Steps back one form at a time: from step 2 to 1, then to 0. From the first step it asks for
  // confirmation if anything was entered, and otherwise leaves at once. After submission it leaves
  // directly, whatever the step, as there is nothing left to lose.
  const goBack = () => {
    if (!isSubmitted && step > 0) showStep(step - 1);
    else if (!isSubmitted && hasInput) setAskingToLeave(true);
    else navigation.goBack();
  };
  // Gives the back key the same steps and the same question as the header. It must stay above the
  // early return for submitted applications, because React needs the same hooks in every render.
  useScreenBackKey(goBack);
  const title = getBrandName(languagesJson.getValue('headerTitle', 'influencerSubmit'));
  if (isSubmitted) {
    return (
      <Screen title={title} onBack={goBack}>
        {/* Players have one application at a time, so their own id identifies it. */}
        <SubmitSuccess requestId={String(userId)} isInactive={isInactive} activationDate={activationDate} />
      </Screen>
    );
  }
  // The fallback satisfies the type of an index that may miss. The step itself stays within the
  // list: it goes down only above 0, and the last step submits instead of going on.
  const { title: heading, Form } = STEPS[step] ?? STEPS[0];
  // Decides three things in the footer: the last step has no counter, its button reads as submit,
  // and pressing it sends the application instead of showing another form.
  const isLast = step === STEPS.length - 1;
  return (
    <View style={styles.page}>
      <Screen
        // Scrolls each new step back to the top.
        key={step}
        title={title}
        onBack={goBack}
        footer={
          <>
            {!isLast && (
              <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.counter}>
                {stringFormatting(text('step'), [step + 1, STEPS.length])}
              </TXText>
            )}
            <MainButton
              title={text(isLast ? 'submit' : 'continue')}
              disabled={!isStepComplete[step]}
              isBusy={isSending}
              onPress={isLast ? submit : () => showStep(step + 1)}
            />
          </>
        }
      >
        <View role="tablist" style={styles.tabs}>
          {STEPS.map(({ tab }, index) => (
            <FormTab
              key={tab}
              number={index + 1}
              title={text(tab)}
              isSelected={index === step}
              // A step without required fields counts as done only after the applicant has seen it.
              isDone={index <= furthestStep && isStepComplete[index] === true}
              onPress={isStepComplete.slice(0, index).every(Boolean) ? () => showStep(index) : undefined}
            />
          ))}
        </View>
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold}>
          {text(heading)}
        </TXText>
        <View style={styles.card}>
          <Form application={application} />
        </View>
      </Screen>
      <Loader isLoading={isUploading} />
      <Sheet
        isOpen={isAskingToLeave}
        title={text('confirmTitle')}
        text={text('confirmSubTitle')}
        main={{ title: text('cancel'), onPress: () => setAskingToLeave(false) }}
        second={{ title: text('continue'), onPress: navigation.goBack }}
        onClose={() => setAskingToLeave(false)}
      />
    </View>
  );
}

/**
 * The tab gets its state ready-made and decides nothing about the order of the steps.
 */
interface TabProps {
  number: number;
  title: string;
  isSelected: boolean;
  /**
   * Ignored for the selected tab, which keeps showing its number even if the step is complete.
   */
  isDone: boolean;
  /** Missing while an earlier step is incomplete. */
  onPress?: () => void;
}

/**
 * A tab without `onPress` is disabled. The screen leaves it out while an earlier step is
 * incomplete: with steps complete as true, false, true, the second tab can be pressed but the
 * third cannot. The first has no earlier steps, and `every` is true for an empty list, so it can
 * always be pressed. The label is set explicitly so that a screen reader reads the title without
 * the number.
 */
const FormTab = ({ number, title, isSelected, isDone, onPress }: TabProps) => (
  <OpacitySurface
    role="tab"
    aria-selected={isSelected}
    aria-label={title}
    disabled={!onPress}
    onPress={onPress}
    style={[styles.tab, number > 1 && styles.nextTab]}
  >
    {isDone && !isSelected ? (
      <Icon name="check-circle-fill" size={normalize(28)} color={THEME.success} />
    ) : (
      <View style={[styles.badge, isSelected && styles.selected]}>
        <TXText type={fontType.BC_12} weight={FONTS.semiBold}>
          {number}
        </TXText>
      </View>
    )}
    <TXText
      type={fontType.BC_12}
      weight={isSelected ? FONTS.semiBold : FONTS.regular}
      color={isSelected ? THEME.accent : THEME.supportingText}
      style={styles.tabTitle}
    >
      {title}
    </TXText>
  </OpacitySurface>
);

/**
 * The badge is 28 wide and high, like the check mark that replaces it, so the titles do not move
 * when a step is done. Its radius of 14 is half of that, which makes it a circle. `nextTab` draws
 * the dividing line on the left of every tab but the first.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  counter: { textAlign: 'center' },
  tabs: { flexDirection: 'row' },
  tab: { alignItems: 'center', flex: 1, gap: normalize(4), minHeight: 48, paddingHorizontal: normalize(4) },
  nextTab: { borderLeftColor: THEME.line, borderLeftWidth: 1 },
  badge: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(14),
    height: normalize(28),
    justifyContent: 'center',
    width: normalize(28),
  },
  selected: { borderColor: THEME.accent, borderWidth: 2 },
  tabTitle: { textAlign: 'center' },
  card: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(16),
    gap: normalize(16),
    padding: normalize(16),
  },
});
