export { Badge, type BadgeProps } from './Badge';
export { Banner, type BannerProps } from './Banner';
export { Busy, Elapsed, Loading } from './Busy';
export { Empty, type EmptyProps } from './Empty';
export { ErrorView, type ErrorViewProps } from './ErrorView';
export { errorText } from './errorText';
export { FailureBanner } from './FailureBanner';
export { QueryView, type QueryViewProps } from './QueryView';
export { Stale, type StaleProps } from './Stale';
