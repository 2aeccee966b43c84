import { OverNotice } from '@/core/newest';

/** Stands above a form that a colleague's change has closed. */
export const FormOver = () => <OverNotice why="این مورد در این میان تغییر کرده است" />;
