export const isShare = (points: number | null): points is number =>
  points !== null && points > 0 && points <= 100;
