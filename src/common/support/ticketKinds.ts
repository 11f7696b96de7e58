import { TicketType } from '#messages/generated/kavuni/ticket/v1/ticket.ts';

export const ticketKinds = [
  { key: 'general', type: TicketType.GENERAL },
  { key: 'feature-request', type: TicketType.FEATURE_REQUEST },
  { key: 'bug', type: TicketType.BUG },
] as const;

export type TicketKind = (typeof ticketKinds)[number]['key'];
