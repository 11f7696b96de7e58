import { useState } from 'react';
import { ActionModal, ActionSheet, Button, Icon } from '#packages/kavuni-ui/index.ts';
import { Toast } from '#packages/kavuni-ui/Toast.ts';
import type { Specimen } from '../specimen.ts';

function Dialog() {
  const [visible, show] = useState(false);
  const close = () => show(false);
  return (
    <>
      <Button title="Open the dialog" onPress={() => show(true)} />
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
    </>
  );
}

function Sheet() {
  const [visible, show] = useState(false);
  const [value, choose] = useState('en');
  return (
    <>
      <Button title="Open the sheet" onPress={() => show(true)} />
      <ActionSheet
        visible={visible}
        title="Language"
        value={value}
        onSelect={choose}
        iconPress={() => show(false)}
        items={[
          { value: 'en', title: 'English' },
          { value: 'tr', title: 'Türkçe' },
          { value: 'fr', title: 'Français' },
        ]}
      />
    </>
  );
}

export const overlays: Specimen[] = [
  { name: 'ActionModal', draw: Dialog },
  { name: 'ActionSheet', draw: Sheet },
  {
    name: 'Toast (Android)',
    draw: () => (
      <Button title="Show a toast" onPress={() => Toast.show('Saved', 'short', 'bottom')} />
    ),
  },
];
