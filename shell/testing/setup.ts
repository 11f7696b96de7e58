import { pretend } from './device.ts';

pretend();
