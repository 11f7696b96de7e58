export { ActionModal } from './ActionModal.tsx';
export { ActionSheet } from './ActionSheet.tsx';
export { Button } from './Button.tsx';
export { CircularProgress, SimpleCircularProgress } from './CircularProgress.tsx';
export { colors } from './colors.ts';
export { Dialog } from './Dialog.tsx';
export { Divider } from './Divider.tsx';
export { Icon } from './Icon.tsx';
export { IconButton } from './IconButton.tsx';
export { KavuniText } from './KavuniText.tsx';
export { KeyboardAwareScrollView } from './KeyboardAwareScrollView.tsx';
export { Navigation } from './navigation/index.ts';
export {
  MultiTouchContext,
  Pressable,
  Switch,
  TouchableHighlight,
  TouchableOpacity,
} from './press/index.tsx';
export { Row } from './Row.tsx';
export { SegmentedButton } from './SegmentedButton.tsx';
export { SelectionGroup } from './SelectionGroup.tsx';
export { TextButton } from './TextButton.tsx';
export { TextField } from './TextField.tsx';
export { ToggleSwitch } from './ToggleSwitch.tsx';
export * from './theme.tsx';
