export { screening } from '../en/screening.ts';
