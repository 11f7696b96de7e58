import { useEffect, useState } from 'react';
import { ScrollView, StatusBar } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { PageFrame } from '#common/PageFrame.tsx';
import { t } from '#i18n/lookup.ts';
import { TextButton } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { ColorList } from './ColorList.tsx';

export interface SetColorParams {
  currentColor?: string;
  /** Called when the parent saves, with `currentColor` if no other colour was chosen. */
  onPress?: (color: string | undefined) => void;
}

export function SetColorPage({ navigation, params }: ScreenProps<SetColorParams>) {
  const { currentColor, onPress } = params;
  const [color, setColor] = useState(currentColor);
  useEffect(() => event('app:settings:setColor'), []);
  return (
    <PageFrame
      title={t('kavuni.family.settings.child_tsx.setColor')}
      right={
        <TextButton
          testID="save"
          size="small"
          title={t('save')}
          onPress={() => {
            onPress?.(color);
            navigation.goBack();
          }}
        />
      }
    >
      {!IS_IPAD && <StatusBar barStyle="light-content" />}
      <ScrollView>
        <ColorList currentColor={currentColor} onPress={setColor} />
      </ScrollView>
    </PageFrame>
  );
}
