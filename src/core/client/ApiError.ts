/** The one failure of a server call. Status 0 means that no answer came. */
export class ApiError extends Error {
  readonly status: number;
  readonly code: string | undefined;
  /** The answer, for fields such as the name of a refused input. */
  readonly data: Record<string, unknown>;

  constructor(status: number, message: string, data: Record<string, unknown> = {}) {
    super(message);
    this.name = 'ApiError';
    this.status = status;
    this.code = typeof data.code === 'string' ? data.code : undefined;
    this.data = data;
  }
}
