import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

export type Headers = Record<string, string>;

interface RpcModule {
  /** Android only. */
  connect(service: string, address: string, insecure: boolean): void;
  /** iOS only. */
  insecureConnections(address: string): void;
  /** Adds a header to all later calls, and replaces an earlier one of the same name. */
  addHeader(name: string, value: string): void;
  /** `message` and the result are encoded messages in base64. An empty result may also be `null`. */
  unaryCustomHeader(
    address: string,
    path: string,
    message: string,
    timeout: number,
    headers: Headers,
  ): Promise<string | null | undefined>;
  serverStream(
    address: string,
    path: string,
    message: string,
    timeout: number,
    headers: Headers,
    streamId: number,
  ): void;
}

export interface StreamFrame {
  streamId: number;
  done: boolean;
  data?: string;
  error?: string;
}

export const GrpcModule: RpcModule = NativeModules.GrpcModule;

export function onStreamFrame(listener: (frame: StreamFrame) => void): void {
  const emitter = IS_IOS ? new NativeEventEmitter(NativeModules.GrpcModule) : DeviceEventEmitter;
  emitter.addListener('ServerStreamData', listener as never);
}

export function openConnection(service: string, address: string, insecure: boolean): void {
  if (!IS_IOS) GrpcModule.connect(service, address, insecure);
  else if (insecure) GrpcModule.insecureConnections(address);
}
