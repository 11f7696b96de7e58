import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { App } from '#app/constants/identity.ts';
import { colors, IS_IOS } from '#app/constants/layout.ts';
import saving from '#assets/animations/saving.json';
import { KeyboardAwareScrollView } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { SettingsHeader, type SettingsHeaderProps } from './SettingsHeader.tsx';
import { useSaving } from './useSaving.ts';

interface SettingsFrame {
  saveSettings: () => void;
  onHardwareBackPress: () => void;
}

interface SettingsBaseProps
  extends Pick<SettingsHeaderProps, 'title' | 'leftMode' | 'leftTitle' | 'onPressLeft'> {
  /** Title of the save button; without it there is no button. */
  rightTitle?: string;
  /** Rejects when the data was not saved. */
  save: () => Promise<unknown>;
  dataChanged?: boolean;
  pressLeftOnSuccess?: boolean;
  /** Shows the saving overlay even when `save` isn't running. */
  isSaving?: boolean;
  receiveRef?: (frame: SettingsFrame) => void;
  children?: ReactNode;
}

const SAVE_COLOR = App.select({ speech: colors.lightishPurple, default: '#484848' });

/** A page with a save button. */
export function SettingsBase({
  title,
  leftMode = 'back',
  leftTitle,
  rightTitle,
  onPressLeft,
  save,
  dataChanged = false,
  pressLeftOnSuccess = false,
  isSaving = false,
  receiveRef,
  children,
}: SettingsBaseProps) {
  const scroll = useRef(new Animated.Value(0)).current;
  const saver = useSaving(save, pressLeftOnSuccess ? onPressLeft : undefined);
  const frame = useLatest<SettingsFrame>({
    saveSettings: saver.saveNow,
    onHardwareBackPress: () => onPressLeft?.(),
  });
  const initialReceiveRef = useRef(receiveRef);
  useEffect(() => {
    initialReceiveRef.current?.({
      saveSettings: () => frame.current.saveSettings(),
      onHardwareBackPress: () => frame.current.onHardwareBackPress(),
    });
  }, []);
  const onScroll = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { y: scroll } } }], {
        useNativeDriver: false,
      }),
    [scroll],
  );

  return (
    <View style={styles.page}>
      <SettingsHeader
        title={title}
        leftMode={leftMode}
        leftTitle={leftTitle}
        onPressLeft={onPressLeft}
        rightMode={typeof rightTitle === 'string' ? 'save' : 'none'}
        rightTitle={rightTitle}
        rightTitleStyle={{ color: dataChanged ? SAVE_COLOR : '#aaa' }}
        onPressRight={() => dataChanged && saver.saveNow()}
        scrollValue={scroll}
      />
      {/* The overlay leaves the header free, so that the user can leave while the page is saving. */}
      <View style={styles.body}>
        <KeyboardAwareScrollView
          keyboardDismissMode="interactive"
          scrollEventThrottle={8}
          onScroll={onScroll}
        >
          {children}
        </KeyboardAwareScrollView>
        {(saver.isSaving || isSaving) && (
          <View style={styles.overlay}>
            <LottieAnimation source={saving} progress={saver.progress} style={styles.animation} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: IS_IOS ? 20 : 0, backgroundColor: 'white' },
  body: { flex: 1 },
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.53)',
  },
  animation: { width: 200, height: 200 },
});
