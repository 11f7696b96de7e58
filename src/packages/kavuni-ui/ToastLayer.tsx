import { useEffect, useState } from 'react';
import { AccessibilityInfo, StyleSheet, Text, View } from 'react-native';
import { type ShownToast, setToastListener } from './Toast.ts';

const DURATION_MS = { short: 2000, long: 3500 };

/** Shows toasts where the platform has none of its own. Render it once, on top of the whole app. */
export function ToastLayer() {
  const [toast, setToast] = useState<ShownToast>();
  useEffect(
    () =>
      setToastListener((next) => {
        AccessibilityInfo.announceForAccessibility(next.text);
        setToast(next);
      }),
    [],
  );
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(undefined), DURATION_MS[toast.duration]);
    return () => clearTimeout(timer);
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
