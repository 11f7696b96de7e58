import { walkOn } from './walks.ts';

walkOn('ios');
