export { GoogleAuthHeaders } from './GoogleAuthHeaders.ts';
export * from './Service.ts';
export * from './scopes.ts';
