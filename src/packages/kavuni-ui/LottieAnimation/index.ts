// Imported without extension, so that browsers get the `.web.tsx` file
export { LottieAnimation } from './LottieAnimation';
export type { AnimationSource } from './types.ts';
