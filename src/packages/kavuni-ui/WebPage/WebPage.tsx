import { WebView } from 'react-native-webview';
import type { WebPageProps } from './types.ts';

/** Shows a web page inside the app, with a loading indicator. */
export const WebPage = ({ url }: WebPageProps) => (
  <WebView source={{ uri: url }} startInLoadingState />
);
