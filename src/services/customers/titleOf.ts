/** How a customer of the kept lists is called: some doctors' names there begin with their title, others don't. */
export const titleOf = ({ ctype, name }: { ctype: string; name: string }): string =>
  ctype === 'doctor' && !name.startsWith('دکتر') ? `دکتر ${name}` : name;
