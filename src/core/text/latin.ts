/** For inputs of Latin text or digits. A text input takes "left" as it stands, whatever the layout's direction. */
export const latin = { textAlign: 'left', writingDirection: 'ltr' } as const;
