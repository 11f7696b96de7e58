import { WebView } from 'react-native-webview';
import type { WebPageProps } from './types.ts';

export const WebPage = ({ url }: WebPageProps) => (
  <WebView source={{ uri: url }} startInLoadingState />
);
