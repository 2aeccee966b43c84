/** What an input becomes by what `ChangeInput` was given. */
export const nextInput = (newest: unknown, change: unknown): unknown =>
  typeof change === 'function' ? change(newest) : change;
