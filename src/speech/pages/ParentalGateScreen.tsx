import { StatusBar, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { ParentalGate } from '#app/gate/ParentalGate.tsx';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { goBack, navigate, replace } from '#app/navigation/service.ts';

interface GateParams {
  /** The page behind the gate. */
  page: string;
  params?: object;
  /** "navigate" closes the gate first; otherwise the page takes its place. */
  action?: string;
}

/** Stands before a page that is the parent's. */
export function ParentalGateScreen({ params }: ScreenProps<GateParams>) {
  const leave = (hasPassed: boolean) => {
    if (hasPassed && params.action !== 'navigate') {
      replace(params.page, params.params);
      return;
    }
    goBack();
    if (hasPassed) navigate(params.page, params.params);
  };
  return (
    <View style={styles.page}>
      {!IS_IPAD && <StatusBar barStyle="light-content" />}
      <ParentalGate length={4} onComplete={leave} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
