import { walkOn } from './walks.ts';

walkOn('android');
