import { useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, TextInput, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colors } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { Divider } from '#common/widgets/Divider.tsx';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Dialog, Pressable } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { PillButton } from '../components/BottomBar.tsx';
import { Chip } from '../components/Chip.tsx';
import { HeaderTexts } from '../components/HeaderTexts.tsx';
import { TestPage } from '../components/TestPage.tsx';
import type { DisorderLabels } from '../disorders.ts';
import type { ChosenKeys } from '../flowPages.ts';

const TEXT_PREFIX = 'kavuni.shared.developmentalTest.disorders_tsx';
const INDEX_TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest.index_tsx';

interface OtherDisorderDialogProps {
  isOpen: boolean;
  close: () => void;
  onDone: (text: string) => void;
}

function OtherDisorderDialog({ isOpen, close, onDone }: OtherDisorderDialogProps) {
  const [text, setText] = useState('');
  const finish = () => {
    onDone(text);
    close();
    setText('');
  };
  return (
    <Dialog visible={isOpen} animationType="slide" onRequestClose={close}>
      <SafeAreaView style={styles.dialog}>
        <Pressable accessibilityRole="button" hitSlop={12} onPress={close} style={styles.cancel}>
          <AppText variant="button1" style={styles.cancelTitle}>
            {t('kavuni.family.settings.addChild_tsx.cancel')}
          </AppText>
        </Pressable>
        <KeyboardAvoidingView behavior={IS_IOS ? 'padding' : undefined} style={styles.form}>
          <TextInput
            autoFocus
            testID="otherDisorder"
            value={text}
            onChangeText={setText}
            placeholder={t(`${TEXT_PREFIX}.typeHere`)}
            placeholderTextColor={colors.warmGreyTwo}
            style={styles.field}
          />
          <PillButton
            title={t(`${TEXT_PREFIX}.done`)}
            testID="otherDisorderDone"
            disabled={!text}
            disabledColor={colors.grayishGray}
            onPress={finish}
          />
        </KeyboardAvoidingView>
      </SafeAreaView>
    </Dialog>
  );
}

interface DisordersProps {
  allDisorders: DisorderLabels;
  disorders: ChosenKeys;
  toggleDisorder: (key: string) => void;
  addDisorder: (text: string) => void;
  onContinue: () => void;
}

export function Disorders({
  allDisorders,
  disorders,
  toggleDisorder,
  addDisorder,
  onContinue,
}: DisordersProps) {
  const [isTyping, setIsTyping] = useState(false);
  const hasAny = Object.keys(disorders).length > 0;
  const logAndContinue = () => {
    logEvent('app:developmentalTest:disorders', { disorders: JSON.stringify(disorders) });
    onContinue();
  };
  return (
    <>
      <TestPage
        bar={
          <PillButton
            title={t(hasAny ? `${TEXT_PREFIX}.continue` : `${TEXT_PREFIX}.noDiagnosis`)}
            testID="disordersContinue"
            onPress={logAndContinue}
          />
        }
      >
        <HeaderTexts
          category={t(`${INDEX_TEXT_PREFIX}.pRELIMINARY`)}
          imageSource={pictures.testSearch}
          title={t(`${TEXT_PREFIX}.developmentalIssues`)}
          description={t(
            `${INDEX_TEXT_PREFIX}.pleaseChooseAnyOfTheFollowingDiagnosesThatYourChildReceived`,
          )}
        />
        <Divider style={styles.divider} />
        <View style={styles.chips}>
          {[...allDisorders].map(([key, label]) => (
            <Chip
              key={key}
              testID={key}
              title={label}
              isChosen={Object.hasOwn(disorders, key)}
              onPress={() => toggleDisorder(key)}
            />
          ))}
          <Chip
            title={t(`${INDEX_TEXT_PREFIX}.other`)}
            onPress={() => setIsTyping(true)}
            style={styles.other}
            titleStyle={styles.otherTitle}
          />
        </View>
      </TestPage>
      {/* Outside `TestPage`: its scroll view would swallow the first tap in the dialog while the keyboard is open */}
      <OtherDisorderDialog
        isOpen={isTyping}
        close={() => setIsTyping(false)}
        onDone={addDisorder}
      />
    </>
  );
}

const styles = StyleSheet.create({
  divider: { marginVertical: 12 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  other: { width: '100%' },
  otherTitle: { textAlign: 'center' },
  dialog: { flex: 1, backgroundColor: 'white' },
  cancel: { alignSelf: 'flex-start', padding: 20 },
  cancelTitle: { color: colors.lavenderBlue },
  form: {
    flex: 1,
    alignItems: 'center',
    // On newer Android versions the keyboard covers the lower part of a dialog
    justifyContent: IS_IOS ? 'center' : 'flex-start',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 468,
    paddingHorizontal: 28,
  },
  field: {
    width: '100%',
    minHeight: 48,
    marginBottom: 60,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.lavenderBlue,
    fontFamily: 'Nunito-SemiBold',
    fontSize: 17,
    color: colors.black,
  },
});
