export const onboardingPages = {};
