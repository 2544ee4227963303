/** The PAN card gets the same privacy notice as the address documents. */
export { EncryptedAndSecure as FilesEncryptedInfo } from '@/platform/features/addressVerification/components/EncryptedAndSecure';
