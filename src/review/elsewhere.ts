/** Who changes a visit beside its rep at this phone. */
export const ELSEWHERE = 'گوشی دیگر شما یا تحلیل گزارش';
