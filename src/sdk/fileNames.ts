/** Whether an untrusted name is safe for a file or folder: not "..", and without slashes. */
export const isSafeFileName = (name: string): boolean =>
  !['', '.', '..'].includes(name) && !/[/\\\0]/.test(name);
