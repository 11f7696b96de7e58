import { useState } from 'react';
import { ActionModal, ActionSheet, Button, Icon, Navigation } from '#packages/kavuni-ui/index.ts';
import { Toast } from '#packages/kavuni-ui/Toast.ts';
import { ToastLayer } from '#packages/kavuni-ui/ToastLayer.tsx';
import type { Specimen } from '../specimen.ts';

function Dialog() {
  const [visible, setVisible] = useState(true);
  const close = () => setVisible(false);
  return (
    <Navigation.Page title="Board">
      <Button title="Open again" onPress={() => setVisible(true)} style={{ margin: 16 }} />
      <ActionModal
        visible={visible}
        headerElement={<Icon name="lock-happy" size={56} color="#ff9700" />}
        title="Leave without saving?"
        subtitle="The changes to <b>Ada's board</b> would be lost."
        actions={[
          { id: 'stay', title: 'Stay' },
          { id: 'leave', title: 'Leave', color: 'danger', type: 'textButton' },
        ]}
        onSelect={close}
        onOutsidePress={close}
      />
    </Navigation.Page>
  );
}

function Sheet() {
  const [visible, setVisible] = useState(true);
  const [value, setValue] = useState('en');
  return (
    <Navigation.Page title="Settings">
      <Button title="Open again" onPress={() => setVisible(true)} style={{ margin: 16 }} />
      <ActionSheet
        visible={visible}
        title="Language"
        value={value}
        onSelect={setValue}
        iconPress={() => setVisible(false)}
        items={[
          { value: 'en', title: 'English' },
          { value: 'tr', title: 'Türkçe' },
          { value: 'fr', title: 'Français' },
        ]}
      />
    </Navigation.Page>
  );
}

export const overlays: Specimen[] = [
  { name: 'ActionModal', isFullScreen: true, draw: Dialog },
  { name: 'ActionSheet', isFullScreen: true, draw: Sheet },
  {
    name: 'Toast',
    draw: () => (
      <>
        <Button title="Show a toast" onPress={() => Toast.show('Saved', 'short', 'bottom')} />
        <ToastLayer />
      </>
    ),
  },
];
