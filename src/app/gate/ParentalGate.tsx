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
import { Fitting } from '#packages/kavuni-ui/Fitting.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { GateLock, gateColor } from './GateLock.tsx';
import { Numpad } from './Numpad.tsx';
import { useSensor } from './useSensor.ts';

export interface ParentalGateProps {
  /** Of the number that a grown-up has to type. */
  length: number;
  /** False when the gate was closed; a wrong number only starts it anew. */
  onComplete: (passed: boolean) => void;
  descriptiveText?: string;
  dontAskForFingerPrint?: boolean;
}

/** Asks for a number that it spells out in words: a child who cannot read stays outside. */
export function ParentalGate({
  length,
  onComplete,
  descriptiveText = t('parentalZone.descriptiveText'),
  dontAskForFingerPrint = false,
}: ParentalGateProps) {
  const { width, height } = useWindowDimensions();
  const isLandscape = width > height;
  const [text, setText] = useState('');
  const isOver = useRef(false);

  const finish = (passed: boolean, gatesource: 'pin' | 'touchid', end: () => void) => {
    if (isOver.current) return;
    isOver.current = true;
    logEvent('gate:complete', { gateresult: passed, gatesource });
    end();
  };
  const askForSensor = useSensor(!dontAskForFingerPrint, () =>
    finish(true, 'touchid', () => onComplete(true)),
  );
  const close = () => {
    playHapticsFile('AHAP/boing');
    finish(false, 'pin', () => onComplete(false));
    if (deviceinfo.edition === 'speech') backgroundMusic.volumeUp();
  };

  return (
    <SafeAreaView style={styles.gate} accessibilityViewIsModal>
      <Fitting {...(isLandscape ? LANDSCAPE : PORTRAIT)}>
        <View style={[styles.top, isLandscape && styles.low]}>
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
        <View style={[styles.body, isLandscape && styles.landscape]}>
          <GateLock
            length={length}
            text={text}
            descriptiveText={descriptiveText}
            reset={() => setText('')}
            onComplete={() => finish(true, 'pin', () => askForSensor(() => onComplete(true)))}
          />
          <Numpad value={text} maxLength={length} onChange={setText} />
        </View>
      </Fitting>
    </SafeAreaView>
  );
}

const BOX = PG_NUMERIC_INPUT_CONTAINER_WIDTH;
const NUMBER = 4 * (BOX + 16) + 16;
/** The number stands beside its keys, or above them. */
const LANDSCAPE = { width: 2 * NUMBER, height: 5.5 * BOX };
const PORTRAIT = { width: NUMBER, height: 9.5 * BOX };

const styles = StyleSheet.create({
  gate: {
    flex: 1,
    paddingTop: IS_ANDROID ? 20 : 0,
    borderRadius: 12,
    backgroundColor: 'white',
    overflow: 'hidden',
  },
  // A low screen gives the titles the room that they need, not their share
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
  low: { marginTop: IS_ANDROID ? 0 : 12 },
  landscape: { flexDirection: 'row' },
});
