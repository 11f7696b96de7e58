import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';

const BLUE = 'rgb(122,151,254)';

interface SelectableProps {
  title: string;
  value: string;
  onChange: (isChosen: boolean) => void;
}

export function Selectable({ title, value, onChange }: SelectableProps) {
  const [isChosen, setIsChosen] = useState(false);
  const toggle = () => {
    setIsChosen(!isChosen);
    onChange(!isChosen);
  };
  return (
    <Pressable
      testID={value}
      accessibilityRole="button"
      accessibilityState={{ selected: isChosen }}
      onPress={toggle}
      style={[styles.chip, isChosen && styles.chosen]}
    >
      <KavuniText variant="body" style={{ color: isChosen ? 'white' : 'rgb(62,62,62)' }}>
        {title}
      </KavuniText>
    </Pressable>
  );
}

interface SelectionGroupProps {
  items: ReadonlyArray<{ value: string; title: string }>;
  onChange: (values: string[]) => void;
}

/** Any number of items can be chosen. */
export function SelectionGroup({ items, onChange }: SelectionGroupProps) {
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set());
  const change = (value: string, isChosen: boolean) => {
    const next = new Set(chosen);
    if (isChosen) next.add(value);
    else next.delete(value);
    setChosen(next);
    onChange(items.flatMap((item) => (next.has(item.value) ? [item.value] : [])));
  };
  return (
    <View style={styles.group}>
      {items.map(({ value, title }) => (
        <Selectable
          key={value}
          value={value}
          title={title}
          onChange={(isChosen) => change(value, isChosen)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  group: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    paddingHorizontal: IS_IPAD ? 108 : 24,
  },
  chip: {
    margin: 6,
    paddingVertical: 10,
    paddingHorizontal: 18,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: BLUE,
  },
  chosen: { backgroundColor: BLUE },
});
