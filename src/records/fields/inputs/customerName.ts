/** A stored customer comes as a bare reference: the form doesn't know its name. */
export const customerName = ({ label }: { label: string }): string => label || 'مشتری انتخاب‌شده';
