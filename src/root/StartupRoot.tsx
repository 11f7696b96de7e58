import { RootApp } from './RootApp.tsx';

export const StartupRoot = () => <RootApp />;
