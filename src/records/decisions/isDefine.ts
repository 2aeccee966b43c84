interface MayDefine {
  by_define?: unknown;
  type?: string | null;
}

/** The request asks for a new customer to be defined: that is done on a form, not by approving it. */
export function isDefine(item: MayDefine | null | undefined): boolean {
  if (typeof item?.by_define === 'boolean') return item.by_define;
  return item?.type?.trim().startsWith('درخواست تعریف') ?? false;
}
