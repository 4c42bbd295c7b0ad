export { chinaDay, chinaTime, DAY, momentOf } from '#/records';
