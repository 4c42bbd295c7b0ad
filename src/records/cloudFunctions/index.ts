/*
 * Merges the function tables of all areas into one map from a function's name to its `Call`, and
 * passes on the helpers for calls, lists and replies. Code that handles any function takes a name,
 * from which `Takes` and `Returns` look up the two halves of its entry. If two tables declare the
 * same name with different types, the merged interface no longer compiles.
 */
import { type AccountFunctions } from './account';
import { type DeviceFunctions } from './devices';
import { type FeedingFunctions } from './feeding';
import { type FirmwareFunctions } from './firmware';
import { type LiveFunctions } from './live';
import { type MemoFunctions } from './memos';
import { type MessageFunctions } from './messages';
import { type PartnerFunctions } from './partner';
import { type PetFunctions } from './pets';
import { type SharingFunctions } from './sharing';
import { type ShopFunctions } from './shop';
import { type SoundFunctions } from './sounds';
import { type StatisticsFunctions } from './statistics';
import { type OnboardingFunctions } from './onboarding';
import { type VideoFunctions } from './videos';

export * from './call';
export * from './list';
export * from './reply';
export { type HighlightOwner } from './videos';

/**
 * Every cloud function that the app calls: the maker's API, as far as it is known here. What no handler in `server/`
 * reads is sent for the maker's server.
 */
export interface CloudFunctions
  extends
    AccountFunctions,
    DeviceFunctions,
    FeedingFunctions,
    FirmwareFunctions,
    LiveFunctions,
    MemoFunctions,
    MessageFunctions,
    PartnerFunctions,
    PetFunctions,
    SharingFunctions,
    ShopFunctions,
    SoundFunctions,
    StatisticsFunctions,
    OnboardingFunctions,
    VideoFunctions {}

export type FunctionName = keyof CloudFunctions;
/**
 * For `audio.delete` this is `{ id: number }`.
 */
export type Takes<Name extends FunctionName> = CloudFunctions[Name]['takes'];
/**
 * Stays `unknown` where an entry gives no second type, as with `audio.delete`, so such a result
 * must be narrowed before use.
 */
export type Returns<Name extends FunctionName> = CloudFunctions[Name]['returns'];
