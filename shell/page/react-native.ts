/**
 * The app's `react-native` in a browser and in tests: react-native-web, with replacements for what it lacks
 * or does differently from a phone.
 */
export * from 'react-native-web';
export { NativeEventEmitter } from '../modules/events.ts';
export { Alert } from './alert.ts';
export { Animated } from './animated.tsx';
export { AppState } from './appState.ts';
export { BackHandler } from './backHandler.ts';
export { Dimensions } from './dimensions.ts';
export { Image } from './image.tsx';
export { Linking } from './linking.ts';
export { Modal } from './modal.tsx';
export { requireNativeComponent } from './nativeViews.tsx';
export { findNodeHandle } from './nodeHandle.ts';
export { NativeModules, Platform } from './platform.ts';
export { Pressable } from './pressable.tsx';
export { Share } from './share.ts';
export { StatusBar } from './statusBar.ts';
export { StyleSheet } from './styleSheet.ts';
export { Switch } from './switch.tsx';
export { TextInput } from './textInput.tsx';
export { ToastAndroid } from './toast.ts';
export { TouchableHighlight, TouchableOpacity } from './touch.tsx';
