import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { WebPageProps } from './types.ts';

export function WebPage({ url }: WebPageProps) {
  const [loadedUrl, setLoadedUrl] = useState('');
  return (
    <View style={styles.page}>
      <iframe
        title={url}
        src={url}
        sandbox=""
        onLoad={() => setLoadedUrl(url)}
        style={{ width: '100%', height: '100%', border: 0 }}
      />
      {loadedUrl !== url && <ActivityIndicator style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
