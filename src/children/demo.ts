import type { Child } from '#messages/generated/apipb/child.ts';

/** Every class has one student who shows what there will be to see of the others. */
export const isDemo = ({ childInfo }: Child): boolean => childInfo.demo === 'true';
