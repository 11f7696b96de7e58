import { WebView } from 'react-native-webview';
import type { WebPageProps } from './types.ts';

/** A page of the web inside the app. It shows by itself that it is loading. */
export const WebPage = ({ address }: WebPageProps) => (
  <WebView source={{ uri: address }} startInLoadingState />
);
