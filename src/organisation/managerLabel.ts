/** A manager who can be given reps. */
export interface ManagerChoice {
  id: string | number;
  name: string;
  company?: string | null;
}

export const managerLabel = ({ name, company }: ManagerChoice): string =>
  company ? `${name} (${company})` : name;

/** Managers as options. Their ids may come as numbers, while a rep names them by a text. */
export const managerOptions = (managers: readonly ManagerChoice[]) =>
  managers.map((one) => ({ value: String(one.id), label: managerLabel(one) }));
