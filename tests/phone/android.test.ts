import { testWalks } from './walks.ts';

testWalks('android');
