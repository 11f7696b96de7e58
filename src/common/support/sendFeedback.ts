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
  // Nothing in the app is sold.
  isUserPremium: true,
  bundleId: deviceinfo.bundleId,
});

let last: Init<Ticket> | undefined;

/** Sent once more after a failure, a message keeps its time: by that the service knows it. */
async function create(service: InstanceType<typeof TicketService>, message: Init<Ticket>) {
  const isSame =
    last &&
    (['message', 'type', 'userId', 'email'] as const).every((key) => last?.[key] === message[key]);
  const ticket = { ...message, time: isSame ? last?.time : now(), device: device() };
  last = ticket;
  const answer = await service.create(ticket);
  if (last === ticket) last = undefined;
  return answer;
}

/** Writes to the support team. Without an address of its own the ticket has the account's. */
export function sendFeedback(
  type: TicketType,
  message: string,
  email = '',
): Promise<CreateTicketRes> {
  const { profile } = store.getState().common;
  return create(new TicketService(), {
    message,
    type,
    userId: profile?.id,
    email: email || profile?.email,
  });
}

/** The same from somebody without an account. */
export const sendRelvaFeedback = (
  type: TicketType,
  message: string,
  email = '',
): Promise<CreateTicketRes> =>
  create(new TicketService(config().discovery), { message, type, userId: 'None', email });
