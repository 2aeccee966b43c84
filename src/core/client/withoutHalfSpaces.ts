/** The server may write half-spaces otherwise, or none: its texts are compared without them. They take no room either. */
export const withoutHalfSpaces = (text: string): string => text.replaceAll('\u200c', '');
