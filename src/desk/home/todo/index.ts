export { Todo } from './Todo';
export { Waiting } from './Waiting';
