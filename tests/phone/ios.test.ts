import { testWalks } from './walks.ts';

testWalks('ios');
