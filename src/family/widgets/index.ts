export { Card } from './Card.tsx';
export { Code, ObjectIDCode } from './Code.tsx';
export { Divider } from './Divider.tsx';
export { Gallery } from './Gallery.tsx';
export { Loading, LoadingIcon } from './Loading.tsx';
export { LoadingCard } from './LoadingCard.tsx';
export { ModalPicker } from './ModalPicker.tsx';
export { ModeSwitchButton } from './ModeSwitchButton.tsx';
export { Section } from './Section.tsx';
