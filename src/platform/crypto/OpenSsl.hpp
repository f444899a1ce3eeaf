// OpenSSL's objects, and bytes as it takes them. Only for the sources of this folder.
#pragma once

#include <openssl/bn.h>
#include <openssl/evp.h>
#include <openssl/param_build.h>

#include <cstddef>

#include "platform/base/Handle.hpp"

namespace platform {

using BigNumber = Handle<BIGNUM, BN_free>;
using CipherState = Handle<EVP_CIPHER_CTX, EVP_CIPHER_CTX_free>;
using KeyContext = Handle<EVP_PKEY_CTX, EVP_PKEY_CTX_free>;
using ParameterBuilder = Handle<OSSL_PARAM_BLD, OSSL_PARAM_BLD_free>;
using Parameters = Handle<OSSL_PARAM, OSSL_PARAM_free>;

inline const unsigned char* Raw(const std::byte* data) {
    return reinterpret_cast<const unsigned char*>(data);
}
inline unsigned char* Raw(std::byte* data) { return reinterpret_cast<unsigned char*>(data); }

}  // namespace platform
