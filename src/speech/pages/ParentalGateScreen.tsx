import { StatusBar, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { ParentalGate } from '#app/gate/ParentalGate.tsx';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { goBack, navigate, replace } from '#app/navigation/service.ts';

interface GateParams {
  /** Route that opens once a parent has passed the gate. */
  page: string;
  params?: object;
  /** With "navigate", the gate closes before the page opens. Otherwise the page replaces the gate. */
  action?: string;
}

export function ParentalGateScreen({ params }: ScreenProps<GateParams>) {
  const closeGate = (hasPassed: boolean) => {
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
      <ParentalGate length={4} onComplete={closeGate} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
