import { useEffect, useState } from 'react';
import { AccessibilityInfo, StyleSheet, Text, View } from 'react-native';
import { onToast, type ShownToast } from './Toast.ts';

const TIME = { short: 2000, long: 3500 };

/** Over the whole app, once: the toasts of a platform that has none of its own. */
export function ToastLayer() {
  const [toast, setToast] = useState<ShownToast>();
  useEffect(
    () =>
      onToast((next) => {
        AccessibilityInfo.announceForAccessibility(next.text);
        setToast(next);
      }),
    [],
  );
  useEffect(() => {
    if (!toast) return;
    const end = setTimeout(() => setToast(undefined), TIME[toast.duration]);
    return () => clearTimeout(end);
  }, [toast]);
  if (!toast) return null;
  return (
    <View style={[styles.layer, toast.position === 'top' ? styles.top : styles.bottom]}>
      <Text role="status" numberOfLines={3} style={styles.toast}>
        {toast.text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 24,
    right: 24,
    zIndex: 1000,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  top: { top: 60 },
  bottom: { bottom: 60 },
  toast: {
    paddingVertical: 10,
    paddingHorizontal: 18,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: 'rgba(40, 40, 40, 0.92)',
    fontFamily: 'Nunito-SemiBold',
    fontSize: 15,
    color: 'white',
  },
});
