import { useRef, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import {
  PG_DESCRIPTION_TEXT_FONT_SIZE,
  PG_HEADER_TEXT_FONT_SIZE,
  PG_NUMERIC_INPUT_CONTAINER_WIDTH,
} from '#app/constants/layout.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { playHapticsFile } from '#app/sounds/haptics.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { ScaleToFit } from '#packages/kavuni-ui/ScaleToFit.tsx';
import { logEvent } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { GateLock, gateColor } from './GateLock.tsx';
import { Numpad } from './Numpad.tsx';
import { useSensor } from './useSensor.ts';

export interface ParentalGateProps {
  /** Number of digits to type. */
  length: number;
  /** `passed` is false if the gate was closed. After a wrong number, the parent can try again. */
  onComplete: (passed: boolean) => void;
  descriptiveText?: string;
  dontAskForFingerPrint?: boolean;
}

/** Asks for a number that is written in words, which keeps out children who can't read. */
export function ParentalGate({
  length,
  onComplete,
  descriptiveText = t('parentalZone.descriptiveText'),
  dontAskForFingerPrint = false,
}: ParentalGateProps) {
  const { width, height } = useWindowDimensions();
  const isLandscape = width > height;
  const [text, setText] = useState('');
  const isFinished = useRef(false);

  const finish = (passed: boolean, gatesource: 'pin' | 'touchid', onFinish: () => void) => {
    if (isFinished.current) return;
    isFinished.current = true;
    logEvent('gate:complete', { gateresult: passed, gatesource });
    onFinish();
  };
  const askToUseSensor = useSensor(!dontAskForFingerPrint, () =>
    finish(true, 'touchid', () => onComplete(true)),
  );
  const close = () => {
    playHapticsFile('AHAP/boing');
    finish(false, 'pin', () => onComplete(false));
    if (deviceinfo.edition === 'speech') backgroundMusic.volumeUp();
  };

  return (
    <SafeAreaView style={styles.gate} accessibilityViewIsModal>
      <ScaleToFit {...(isLandscape ? LANDSCAPE_SIZE : PORTRAIT_SIZE)}>
        <View style={[styles.top, isLandscape && styles.landscapeTop]}>
          <Pressable
            testID="closeParentalGate"
            accessibilityRole="button"
            accessibilityLabel={t('parentalZone.cancelText')}
            hitSlop={15}
            style={styles.close}
            onPress={close}
          >
            <Image source={pictures.close} style={styles.closePicture} />
          </Pressable>
          <View style={styles.titles}>
            <AppText
              variant="display3"
              accessibilityRole="header"
              allowFontScaling={false}
              testID="parentalGateHeader"
              style={styles.title}
            >
              {t('parentalZone.headerText')}
            </AppText>
            <AppText variant="display1" allowFontScaling={false} style={styles.explanation}>
              {t('parentalZone.headerDescriptionText')}
            </AppText>
          </View>
        </View>
        <View style={[styles.body, isLandscape && styles.landscapeBody]}>
          <GateLock
            length={length}
            text={text}
            descriptiveText={descriptiveText}
            reset={() => setText('')}
            onComplete={() => finish(true, 'pin', () => askToUseSensor(() => onComplete(true)))}
          />
          <Numpad value={text} maxLength={length} onChange={setText} />
        </View>
      </ScaleToFit>
    </SafeAreaView>
  );
}

const BOX_WIDTH = PG_NUMERIC_INPUT_CONTAINER_WIDTH;
const NUMBER_WIDTH = 4 * (BOX_WIDTH + 16) + 16;
/** Minimum sizes of the content: with the number beside the keypad, or above it. */
const LANDSCAPE_SIZE = { width: 2 * NUMBER_WIDTH, height: 5.5 * BOX_WIDTH };
const PORTRAIT_SIZE = { width: NUMBER_WIDTH, height: 9.5 * BOX_WIDTH };

const styles = StyleSheet.create({
  gate: {
    flex: 1,
    paddingTop: IS_ANDROID ? 20 : 0,
    borderRadius: 12,
    backgroundColor: 'white',
    overflow: 'hidden',
  },
  // `minHeight`, since on a low screen the titles need more than 9%
  top: { minHeight: '9%', flexDirection: 'row', marginTop: 20 },
  close: { alignSelf: 'flex-start', margin: 15 },
  closePicture: { width: 20, height: 20 },
  titles: { flex: 1, marginRight: 64 },
  title: { fontSize: PG_HEADER_TEXT_FONT_SIZE, color: gateColor, textAlign: 'center' },
  explanation: {
    fontSize: PG_DESCRIPTION_TEXT_FONT_SIZE,
    color: '#898989',
    textAlign: 'center',
    marginHorizontal: 4,
  },
  body: { flex: 1, marginTop: 15, borderTopWidth: 1, borderTopColor: 'lightgrey' },
  landscapeTop: { marginTop: IS_ANDROID ? 0 : 12 },
  landscapeBody: { flexDirection: 'row' },
});
