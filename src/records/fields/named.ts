export const NAMED = 'name:';
