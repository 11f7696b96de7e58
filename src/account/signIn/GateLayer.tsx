import { StyleSheet, View } from 'react-native';
import { ParentalGate } from '#app/gate/ParentalGate.tsx';
import { useBackKey } from '#common/useBackKey.ts';
import { t } from '#i18n/lookup.ts';

export function GateLayer({ onComplete }: { onComplete: (passed: boolean) => void }) {
  useBackKey(() => onComplete(false));
  return (
    <View style={styles.gate}>
      <ParentalGate
        length={4}
        dontAskForFingerPrint
        descriptiveText={t('kavuni.family.boarding.boarding_tsx.toContinuePleaseEnterTheNumbers')}
        onComplete={onComplete}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  gate: { ...StyleSheet.absoluteFill, zIndex: 900, backgroundColor: 'white' },
});
