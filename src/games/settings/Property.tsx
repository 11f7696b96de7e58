import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import { descriptionAdress, type SchemaProperty, titleAdress } from '../settingsSchema.ts';
import {
  BooleanSetting,
  type EditorProps,
  EnumSetting,
  NumberSetting,
  StringSetting,
} from './editors.tsx';

function editorOf({ type, enum: values }: SchemaProperty): ComponentType<EditorProps> | undefined {
  if (type === 'boolean') return BooleanSetting;
  if (type === 'integer') return NumberSetting;
  if (type === 'string') return values.length ? EnumSetting : StringSetting;
  return undefined;
}

/** The row of a setting. */
export function Property(props: EditorProps) {
  const { property, kv } = props;
  const Editor = editorOf(property);
  const description = kv[descriptionAdress(property.id)];
  return (
    <>
      <View style={styles.row}>
        <View style={styles.texts}>
          <KavuniText variant="title3" numberOfLines={1} style={styles.title}>
            {kv[titleAdress(property.id)]}
          </KavuniText>
          {description && (
            <KavuniText variant="caption" color="textSecondary" numberOfLines={2}>
              {description}
            </KavuniText>
          )}
        </View>
        <View style={styles.editor}>{Editor && <Editor {...props} />}</View>
      </View>
      <Divider size="thin" />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 64, paddingVertical: 12 },
  texts: { width: '70%', paddingRight: 12 },
  // Smaller than the section's heading, unlike the default size of `title3`.
  title: { fontSize: 20 },
  editor: { width: '30%', alignItems: 'flex-end' },
});
