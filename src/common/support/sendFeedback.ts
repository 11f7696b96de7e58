import { store } from '#app/store/index.ts';
import type {
  CreateTicketRes,
  Ticket,
  TicketDevice,
  TicketType,
} from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import type { Init } from '#messages/message.ts';
import { now } from '#messages/time.ts';
import { config } from '#sdk/config.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { TicketService } from '#sdk/rpc/clients.ts';

const device = (): Init<TicketDevice> => ({
  appVersion: deviceinfo.appVersion,
  buildNumber: String(deviceinfo.buildNumber),
  os: OPERATING_SYSTEM,
  osVersion: deviceinfo.systemVersion,
  vendorId: deviceinfo.uniqueId,
  // Nothing is sold in the app, so every user counts as premium.
  isUserPremium: true,
  bundleId: deviceinfo.bundleId,
});

let lastTicket: Init<Ticket> | undefined;

/**
 * Sends a ticket. A message that is sent again after a failure keeps its original time: the service
 * ignores a second ticket with the same user, message and time.
 */
async function createTicket(service: InstanceType<typeof TicketService>, content: Init<Ticket>) {
  const isSame =
    lastTicket &&
    (['message', 'type', 'userId', 'email'] as const).every(
      (key) => lastTicket?.[key] === content[key],
    );
  const ticket = { ...content, time: isSame ? lastTicket?.time : now(), device: device() };
  lastTicket = ticket;
  const response = await service.create(ticket);
  if (lastTicket === ticket) lastTicket = undefined;
  return response;
}

/** Sends a message to the support team, by default with the account's e-mail address. */
export function sendFeedback(
  type: TicketType,
  message: string,
  email = '',
): Promise<CreateTicketRes> {
  const { profile } = store.getState().common;
  return createTicket(new TicketService(), {
    message,
    type,
    userId: profile?.id,
    email: email || profile?.email,
  });
}

/** Sends a message to the support team without an account. */
export const sendRelvaFeedback = (
  type: TicketType,
  message: string,
  email = '',
): Promise<CreateTicketRes> =>
  createTicket(new TicketService(config().discovery), { message, type, userId: 'None', email });
