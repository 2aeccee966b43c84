export { AssistantReviewScreen } from './AssistantReviewScreen';
