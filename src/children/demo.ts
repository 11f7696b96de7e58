import type { Child } from '#messages/generated/apipb/child.ts';

/** Whether the child is a class's sample student, whose report shows sample data. */
export const isDemo = ({ childInfo }: Child): boolean => childInfo.demo === 'true';
