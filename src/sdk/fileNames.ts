/** Whether a name from outside can be one folder or file, and nothing else. */
export const canNameFolder = (name: string): boolean =>
  !['', '.', '..'].includes(name) && !/[/\\\0]/.test(name);
