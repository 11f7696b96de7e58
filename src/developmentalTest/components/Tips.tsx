import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colors, developmentalTestPrimaryColor } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Dialog, Pressable } from '#packages/kavuni-ui/index.ts';
import { ScrollWithBar } from '#packages/kavuni-ui/ScrollWithBar.tsx';
import type { Area } from '../questions.ts';
import type { AdviceBand } from '../results.ts';
import { PillButton } from './BottomBar.tsx';

interface AreaProps {
  /** The area whose tips are shown. */
  k: Area;
  result: AdviceBand;
  category: string;
  description: string;
}

interface TipsProps extends AreaProps {
  isActive: boolean;
  onClose: () => void;
}

export const Tips = ({ k, result, category, description, isActive, onClose }: TipsProps) => (
  <Dialog
    visible={isActive}
    animationType="slide"
    presentationStyle="pageSheet"
    onRequestClose={onClose}
  >
    <SafeAreaView style={styles.sheet}>
      <ScrollWithBar
        space={24}
        contentContainerStyle={styles.content}
        barStyle={styles.bar}
        bar={
          <PillButton
            title={t('done')}
            color={developmentalTestPrimaryColor}
            testID="tipsDone"
            onPress={onClose}
          />
        }
      >
        <Image source={pictures.testNotice} style={styles.notice} />
        <AppText variant="display1" accessibilityRole="header" style={styles.centred}>
          {category}
        </AppText>
        <AppText variant="body2" style={[styles.centred, styles.description]}>
          {description}
        </AppText>
        {result.advices[k]?.advices.map(({ title, text }) => (
          <View key={title} style={styles.tip} testID="tip">
            <View style={styles.top}>
              <AppText variant="button1" style={styles.title}>
                {title}
              </AppText>
              <Image source={pictures.testIdea} style={styles.idea} />
            </View>
            <AppText variant="body2">{text}</AppText>
          </View>
        ))}
      </ScrollWithBar>
    </SafeAreaView>
  </Dialog>
);

interface TipsButtonProps extends AreaProps {
  index: number;
  isActive: boolean;
}

export function TipsButton({ index, isActive, ...tipsProps }: TipsButtonProps) {
  const [isOpen, setIsOpen] = useState(isActive);
  const tipCount = tipsProps.result.advices[tipsProps.k]?.advices.length ?? 0;
  return (
    <>
      <Pressable
        testID={`tips-${index}`}
        accessibilityRole="button"
        onPress={() => setIsOpen(!isOpen)}
        style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
      >
        <AppText variant="button1" style={[styles.centred, styles.pillTitle]}>
          {t('kavuni.shared.developmentalTest.report_tsx.seeThisTipCountIndexTips', { tipCount })}
        </AppText>
      </Pressable>
      <Tips {...tipsProps} isActive={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, backgroundColor: 'white' },
  content: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 576,
    paddingHorizontal: 24,
    paddingTop: 32,
  },
  notice: { alignSelf: 'center', width: 48, height: 48, marginBottom: 16 },
  centred: { textAlign: 'center' },
  description: { marginTop: 12, marginBottom: 24 },
  tip: {
    marginBottom: 16,
    padding: 20,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.lavenderBlue,
    backgroundColor: 'white',
  },
  top: { flexDirection: 'row', alignItems: 'center', marginBottom: 8 },
  title: { flex: 1, marginRight: 12, color: colors.lavenderBlue },
  idea: { width: 32, height: 32 },
  bar: { alignItems: 'center', paddingHorizontal: 28, paddingVertical: 16 },
  pill: {
    alignSelf: 'center',
    justifyContent: 'center',
    width: '70%',
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderWidth: 2,
    borderRadius: 28,
    borderColor: colors.lavenderBlue,
  },
  pressed: { opacity: 0.7 },
  pillTitle: { color: colors.lavenderBlue },
});
